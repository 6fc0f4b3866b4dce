namespace Solvane.Game.WorldMap;

/// <summary>Open land in another region than the player's: it tells in which.</summary>
[LanguageKeys]
public sealed class TileInfoOtherRegion : TileInfoPanel
{
    private const string Region = "region_colon";
    private const string Empty = "empty_tile_tag";

    protected override bool Fill()
    {
        SetTitle(Target.Cache?.Realm is { } realm
            ? $"{LanguageContext.GetText(Region)} {Label.Escape(realm.Name)}"
            : LanguageContext.GetText(Empty));
        return true;
    }
}
