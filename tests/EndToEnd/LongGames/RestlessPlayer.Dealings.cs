/*
 * Offers a table of occasional actions, each a label with a function that tries the action on the
 * current Player and answers with a text. An empty text means that there was nothing to do;
 * otherwise it tells what was tried and mostly ends with what Do told. Entries find a random
 * candidate through With or Pick and wrap it in a task, while those that need several steps are
 * methods below the table. All of them lean on the shared Player, Home, game and dice, and IsRare
 * holds some back. Where the real window changes local state itself, the method does so too,
 * because the task alone would leave Home or Player behind.
 */
using Solvane.Packages.Purchasing;

namespace Solvane.Tests.EndToEnd;

/// <content>What players do now and then: with dropships, shops, names, letters and lists.</content>
internal sealed partial class RestlessPlayer
{
    /// <summary>
    /// Subtypes for a dropship that is built or changed. Each must be one that FindMold knows as a
    /// CarrierMold, because Make looks it up by this name.
    /// </summary>
    private static readonly string[] dropships = ["combat", "speed", "contest", "cargo"];

    /// <summary>
    /// Each read builds a new array, and the functions look at Player only when called, so they see
    /// the player of that moment even after the game has loaded anew. An action listed twice weighs
    /// double in an even draw. A dropship below level 1 gets a random subtype, while a built one
    /// keeps its own. The day's bonus is collected if there is one; otherwise a rare turn grants
    /// one for a day, which a later turn can collect.
    /// </summary>
    private (string, Func<string>)[] Dealings =>
    [
        ("settle", () => Player.realmUID.HasUniqueId() ? "" : Do(new CityPlaceTask())),
        ("raise a dropship", () => With(Player.marchCarriers, one =>
            new CarrierUpgradeTask(one, Make(one.Level < 1 ? Pick(dropships)! : one.subtype, one.Level), IsRare))),
        ("change a dropship", () =>
            With(Player.marchCarriers.Where(one => one.Level > 0), one => new CarrierChangeTask(one, Make(Pick(dropships)!, one.Level)))),
        ("scrap traps", ScrapTraps),
        ("supply shop", () => With(Player.SupplyShop?.supplyItems ?? [], one => new BuySupplyShopItemTask(
            one.TargetSubtype, one.TargetSubtype, Player.SupplyShopBundle?.Bundle, 1, ActionLocation.SupplyShop, ActionType.Buy))),
        ("gift of the news", () => With(Player.News ?? [], one => new ClaimNewsRewardTask(one))),
        ("pay", Pay), ("offer", BuyOffer),
        ("day's bonus", () => Player.CanCollectBonusReward() ? Do(new CollectDailyBonusRewardTask())
            : IsRare ? Prepare(player =>
                (player.BonusDailyReward, player.BonusDailyExpireTime) = ("daily_shards", game.Now + CommonTimeUtils.SecondsPerDay)) : ""),
        ("block", () => With(FindNeighbours(), one => new PlayerBlockTask(one.UniqueId, one.Name, one.PlayerIcon))),
        ("unblock", () => With(Player.blockedPlayers, one => new PlayerUnblockTask(one.Target))),
        ("write a letter", () => IsRare ? Afterwards(With(FindNeighbours(), one => new ChatMessageTask(
            ChatRoomType.Message, ChatDisplayRoomType.Message, Pick(wordsOfAlliances)!, one.UniqueId))) : ""),
        ("read letters", () => With(Player.conversations, one => new MarkConversationReadTask(one))),
        ("throw letters away", () => IsRare ? With(Player.conversations, one => new DeleteConversationTask(one)) : ""),
        ("new name", () => IsRare ? Do(new PlayerRenameTask(NewWord(), ActionLocation.PlayerProfile)) : ""),
        ("hero's name", () =>
            Player.GetHero() is { } hero ? Do(new UseHeroRenameItemTask("hero_rename", hero, NewWord(), ActionLocation.Hero)) : ""),
        ("hero's face", () => Player.GetHero() is { } hero && Player.Inventory.HasItem("hero_icon")
            ? Do(new UseHeroChangeIconItemTask("hero_icon", hero, dice.Next(4), ActionLocation.Hero))
            : ""),
        ("improve what is worn", () =>
            With(Player.GetHero()?.equipped ?? [], one => new EquippedItemUpgradeTask(Player.GetHero(), one, ActionLocation.HeroEquip))),
        ("melt what is worn",
            () => IsRare ? With(Player.GetHero()?.equipped ?? [], one => new DismantleEquippedItemTask(Player.GetHero(), one)) : ""),
        ("move a structure", MoveStructure), ("move a structure", MoveStructure),
        ("study at once", () => With(
            Documents.GetMolds<ResearchMold>()!.Where(one =>
                SharedResearchUtils.ValidateUpgrade(one.subtype, instantUpgrade: true) == ResearchValidationResult.Success),
            one => new UpgradeResearchTask(one.subtype, instantUpgrade: true))),
        ("challenge's pay", ClaimChallenge),
        ("raise the hero for credits", () => RaiseHero(SharedPlayerUtils.GetService<ICostService>()!.GetAllianceCurrencySubtype()!)),
        ("buy for something else", () => With(
            Documents.GetMolds<ItemMold>()!.Where(one => one.item_costs is { Length: > 1 }),
            one => new BuyItemTask(one.subtype, dice.Next(1, 3),
                dice.Next(one.item_costs!.Length), ActionLocation.ItemStore, ActionType.Buy))),
        ("one objective", ClaimOne), ("one objective", ClaimOne),
        ("step of a tutorial", () => With(Documents.GetMolds<TutorialMold>() ?? [], one => new TutorialTask(one.subtype))),
        ("end of a tutorial",
            () => IsRare ? With(Documents.GetMolds<TutorialMold>() ?? [], one => new CompleteTutorialTask(one.subtype)) : ""),
        ("choose messages", () => With<BaseTask>(
            [new EnablePushTask(), new DisablePushTask(), new SetPushPreferencesTask(dice.Next(99), dice.Next(9))], one => one)),
        ("look through the inbox", LookThroughInbox), ("look through the inbox", LookThroughInbox),
        ("look again", () => Do(Pick<BaseTask>([
            new PlayerReloadChallengesTask(), new PlayerReloadNewsTask(),
            new PlayerReloadSupplyShopTask(), new HeroFindCapturedTask(), new BattlePassRefreshTask(),
            PlayerUpdateSalesTask.CreateDailyOffersTask(), PlayerUpdateSalesTask.CreateRecoverySaleTask(),
            new AllianceLoadCacheXPTask(), new AllianceRalliesTask(), new MarchValidateTask(), new StoreOwnedTask(),
        ])!)),
        ("new missions", () => Player.Controller!.GetMissionController().IsExpired() ? Do(new MissionRefreshTask()) : ""),
        ("mission with dropships", () => With(Player.missions.Where(one => one.CarriersRequired > 0), one => new MissionStartTask(
            one, false, [.. Player.marchCarriers.OrderBy(_ => dice.Next()).Take(one.CarriersRequired)]))),
        ("remember", () =>
            With(Documents.GetMolds<PreferenceMold>() ?? [], one => new PlayerPreferenceSetTask(one.subtype, $"{{\"{NewWord()}\":1}}"))),
        ("mailing list", () => IsRare ? Do(new JoinMailingListTask("someone@example.org")) : ""),
    ];

    /// <summary>
    /// Describes the wanted dropship by turning the mold of the subtype into a Carrier and giving
    /// it the level. The tasks above take subtype and level from one object, so both must be set
    /// here.
    /// </summary>
    private static Carrier? Make(string subtype, int level)
    {
        var made = (Carrier?)Documents.FindMold<CarrierMold>(subtype);
        // The level is set only if there is a carrier; otherwise the caller gets null.
        made?.Level = level;
        return made;
    }

    /// <summary>The window takes the traps away without waiting for the server, who may say no only where nothing is slow.</summary>
    private string ScrapTraps()
    {
        // Only defence units count as traps, and a home without any ends the turn here.
        if (Pick(Home.units.Where(one => one.IsDefenseUnit())) is not { } trap)
            return "";
        // The upper bound of Next is exclusive, hence the 1 added: a stack of 5 gives Next(1, 6),
        // so 1 to 5, and a stack of 300 is cut to 20 and gives 1 to 20.
        long number = dice.Next(1, (int)Math.Min(trap.Quantity, 20) + 1);
        var task = new DiscardUnitTask(trap.subtype, number);
        // An order that the task itself rejects is not sent, and the turn counts as nothing done.
        if (!task.Validate())
            return "";
        // Copied first, since the handler and the returned text still need the subtype when
        // RemoveUnits has already changed the stack.
        string kind = trap.subtype;
        // Without a link the traps go only when the request has been received, so the handler must
        // be in place before Do.
        if (game.Link == null)
            task.RequestReceivedEvent.Add((_, _) => Home.RemoveUnits(kind, number));
        string told = Do(task);
        // Over a link they go at once, whatever the answer will be. Just one of the two branches
        // removes them, or they would be taken twice. DiscardUnitTask is listed in immediate, so
        // that IsForLater does not put the order off while the traps are already gone.
        if (game.Link != null)
            Home.RemoveUnits(kind, number);
        return $"{kind} {told}";
    }

    /// <summary>
    /// Buys a pack in two steps: StorePayTask brings a payment, and its answer starts
    /// StorePurchaseTask, which delivers the pack for that payment.
    /// </summary>
    private string Pay()
    {
        // Kept in a variable so that one reading of IsRare holds for all packs in the filter
        // below; the next line asks IsRare separately.
        bool isOffer = IsRare;
        // An offer needs RequireUnlock and a running sale that targets the pack. An ordinary pack
        // needs RequireUnlock to be false, and its sales are not looked at.
        if (!IsRare || Pick(SharedPlayerUtils.GetInstanceManager()!.Shop.GetPurchases().Values.Where(one =>
            one.RequireUnlock == isOffer && (!isOffer || Player.sales.Exists(sale => IsRunning(sale, one))))) is not { } pack)
            return "";
        var pay = new StorePayTask(pack.Sku, pack.subtype);
        pay.Answered.Add((_, payment) =>
        {
            // No payment means nothing to deliver.
            if (payment == null)
                return;
            var delivery = new StorePurchaseTask(pack, payment);
            // The purchase is marked when the delivery's request has been received, not at
            // payment. The sale is looked up by the payment's product and time, so it is the one
            // that belonged to that moment.
            delivery.RequestReceivedEvent.Add((_, _) => SharedPurchaseUtils.MarkPurchased(
                Player, pack, SharedPurchaseUtils.GetTargetSale(Player, pack, payment.ProductId, payment.Time), payment.Time));
            // Executed after its handler is attached, so that an early answer is not missed.
            delivery.Execute();
        });
        return $"{pack.subtype} {Do(pay)}";

        // The grace period does not count: a sale just past its end is no longer offered here, nor
        // is one already purchased.
        static bool IsRunning(Sale sale, Purchase pack) =>
            sale.TargetPurchase == pack.subtype && !sale.IsExpired(includeGracePeriod: false) && !sale.Purchased;
    }

    /// <summary>
    /// Buys an offer that is paid with goods in the game instead of money. If no running sale has
    /// costs, a rare turn adds one to a random sale that has an expiry time, so that a later turn
    /// can find it.
    /// </summary>
    private string BuyOffer()
    {
        if (Pick(Player.sales.Where(one =>
            one.costs.Count > 0 && !one.IsExpired(includeGracePeriod: false) && !one.Purchased)) is not { } sale)
            return IsRare ? Prepare(player =>
                Pick(player.sales.Where(one => one.ExpireTime > 0))?.costs.Add(new Cost("currency", "currency4", dice.Next(1000)))) : "";
        Purchase pack = SharedPlayerUtils.GetInstanceManager()!.Shop.GetPurchase(sale.TargetPurchase)!;
        // This goes past Do, so the game is settled by hand afterwards. The result is the one
        // known at the call, before settling.
        BuyResultType result = PurchasingManager.Instance.BuyForCosts(pack, sale, null, null);
        game.Settle();
        return $"{pack.subtype} {result}";
    }

    /// <summary>
    /// Takes a random movable structure and a random free plot for it. If there is no such plot or
    /// the player has no item for moving, With gets null in place of a task.
    /// </summary>
    private string MoveStructure() => With(Home.structures.Where(MoveStructureItemTask.IsMovable), one =>
        MoveStructureItemTask.GetFreePlots(Home, one).ToArray() is { Length: > 0 } free
        && Player.Inventory.Get(MoveStructureItemTask.ItemSubtype) is { } item
            ? new MoveStructureItemTask(item, one, Pick(free), ActionLocation.Structure) : null);

    /// <summary>The window marks what it shows.</summary>
    private string LookThroughInbox()
    {
        var parser = new NotificationParser();
        // An unread entry only chooses the tab; with none unread there is nothing to look at.
        if (Pick(Player.notifications.Where(one => !one.Read)) is not { } entry)
            return "";
        NotificationCategory tab = parser.GetCategory(entry);
        // The whole tab is marked, not just the chosen entry, as the task below names only the
        // category. The marks are set before the order goes out, which is why
        // MarkNotificationsReadTask is listed in immediate.
        foreach (Notification one in Player.notifications.Where(one => parser.GetCategory(one) == tab))
            one.Read = true;
        return $"{tab} {Do(new MarkNotificationsReadTask(tab))}";
    }

    private string ClaimOne()
    {
        // Takes the first objective in the order of the molds, not a random one, whose next level
        // exists and has its requirements met. A player at level 2 is checked against level 3;
        // past the last level GetLevelAt gives null and the objective is skipped.
        ObjectiveMold? reached = Documents.GetMolds<ObjectiveMold>()!.Find(one =>
            one.GetLevelAt(LevelOf(one) + 1) is { } next && RequirementUtils.CheckRequirementsMet(next.requirements));
        return reached == null ? "" : $"{reached.subtype} {Do(new ObjectiveCollectTaskSLV(reached.subtype, LevelOf(reached) + 1))}";
        // Temporary objectives are kept in a list of their own. One without a record counts as
        // level 0, so its first claim is for level 1.
        static int LevelOf(ObjectiveMold one) =>
            (one.temporary ? Player.tempObjectives.Get(one.subtype) : Player.GetObjective(one.subtype))?.Level ?? 0;
    }

    private string ClaimChallenge()
    {
        if (Pick(Player.NetworkChallenges?.pastChallenges ?? []) is not { } challenge)
            return "";
        // The shared helper is called directly instead of through Do, so the game is settled here
        // whether or not it paid.
        bool isPaid = SharedChallengeUtils.ClaimChallenge(challenge);
        game.Settle();
        return isPaid ? challenge.subtype : "";
    }
}
