/*
 * Opens the hero windows, some with fixed values and some with the sample player's own heroes and
 * gear.
 */
namespace Solvane.Game.Gallery;

/// <summary>The windows about the hero.</summary>
internal sealed class HeroSamples : WindowSamples
{
    public HeroSamples()
    {
        Add<HeroLevelUpPanel>((window, _) => window.Init(10));
        // The player must hold at least one captured hero, here and for the rename window below.
        Add<HeroRevivePanel>((window, player) => window.Init(player.GetCapturedHeroes()[0]));
        Add<HeroSkillResetPanel>((window, _) => window.Init(24, HeroSkillCategoryType.General));
        Add<HeroRenamePanel>((window, player) => window.Init(player.GetCapturedHeroes()[0]));
        Add<HeroExecutionRewardPanel>((window, _) =>
            window.Init("Captain Vale", HeroAvatarType.hero_avatar_male_2, new HeroExecuteReward(2, "bundle_crafting_loot_epic")));
        Add<HeroAvatarPreviewPanel>((window, _) => window.Init(HeroAvatarType.hero_avatar_female_1));
        // The hero needs two pieces of equipped gear: this window shows the first and the
        // disassembly window takes the second.
        Add<ViewGearPanel>((window, player) => window.SetGear(player.GetHero()!.equipped[0], crafting: false));
        Add<GearDisassemblePanel>((window, player) => window.SetWindow(player.GetHero()!.equipped[1]));
    }
}
