/*
 * Completes a PlayerMold from the live player, converting the lists into their document types. A
 * realm or alliance uid that is unset leaves the document's own field untouched.
 */
namespace Solvane.GameModel.Data;

/// <content>What a player's document holds beside the members that are taken over one by one.</content>
public partial class Player
{
    partial void Complete(PlayerMold document)
    {
        if (realmUID.HasUniqueId())
            document.realm_uid = realmUID.GetUniqueId();
        if (allianceUID.HasUniqueId())
            document.allianceUid = allianceUID.GetUniqueId();
        document.sales = ToDocuments<SaleMold>(sales);
        document.marches = ToDocuments<MarchMold>(marches);
        document.missions = ToDocuments<MissionMold>(missions);
        document.cities = ToDocuments<CityMold>(cities);
        document.objectives = ToDocuments<ObjectiveMold>(objectives);
        document.private_locations = ToDocuments<PrivateLocationMold>(privateLocations);
        // An empty list is written as null; otherwise the entries are copied into a new
        // collection.
        document.notifications = notifications.Count == 0 ? null : [.. notifications];
        document.vip_expire_ts = VipExpireTime;
        // The chapters are held in lazy wrappers, so each is resolved by GetInstance before
        // conversion.
        document.battle_chapters = ToDocuments<BattleChapterMold>(battleChapters?.ConvertAll(lazy => lazy.GetInstance()));
        document.titan_chapters = ToDocuments<TitanChapterMold>(titanChapters?.ConvertAll(lazy => lazy.GetInstance()));
    }
}
