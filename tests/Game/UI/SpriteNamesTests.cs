/*
 * Turns all values of several enums into sprite names and checks that each name loads a sprite
 * from the repository's content.
 */
namespace Solvane.Game.Tests;

public sealed class SpriteNamesTests
{
    [Fact]
    public void Everything_that_the_windows_show_has_a_picture()
    {
        using var host = HeadlessHost.Start(content: Repository.Content);
        string?[] names =
        [
            .. Enum.GetValues<ResearchType>().Select(SpriteUtils.GetResearchSpriteName),
            .. Enum.GetValues<HeroSkillType>().Select(SpriteUtils.GetHeroSkillSpriteName),
            .. Enum.GetValues<ItemType>().Select(SpriteUtils.GetItemSpriteName),
            .. Enum.GetValues<ItemType>().Select(SpriteUtils.GetItemLargeSpriteName),
            .. Enum.GetValues<BuffType>().Select(SpriteUtils.GetBuffSpriteName),
            .. Enum.GetValues<ChallengeType>().Select(SpriteUtils.GetChallengeSpriteName),
            .. Enum.GetValues<ButtonType>().Select(ButtonUtils.GetSpriteName),
            SpriteUtils.GetLootCrateBoxSpriteName(ItemType.Bundle_UFOCrate),
            SpriteUtils.GetLootCrateLidSpriteName(ItemType.Evolved_Crate),
        ];
        // OfType drops null, so a value that has no sprite name passes. What remains, and is
        // listed on failure, are the names that load nothing.
        Assert.Empty(names.OfType<string>().Distinct().Where(name => Resources.Load<Sprite>(name) == null));
        // A wrong name may still load some picture, so two of the mappings are pinned by their
        // text.
        Assert.Equal("item_shop_speedup3m", SpriteUtils.GetItemSpriteName(ItemType.Boost_3m));
        Assert.Equal("item_large_shop_heroxp", SpriteUtils.GetBuffSpriteName(BuffType.HeroXP));
    }
}
