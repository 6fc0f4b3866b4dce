/*
 * Brings the hero's energy, experience, gear, skills and icon in line with the server's copy of
 * the player. FollowHero leads and hands gear and skills to a helper each. Experience, gear,
 * skills and the hero's icon are compared first, and their events are raised only on a difference.
 */
namespace Solvane.GameModel.Rules;

/// <content>The hero, who may have been captured while the player was still busy with it.</content>
internal sealed partial class PlayerCorrection
{
    private void FollowHero()
    {
        // Unless both sides have a hero and the two are equal, nothing is copied, not even the
        // player's icon.
        if (player.FindHero() is not { } hero || known.FindHero() is not { } other || !other.Equals(hero))
            return;
        hero.SetEnergy(other.Energy);
        if (hero.Xp != other.Xp)
        {
            hero.SetXp(other.Xp);
            SharedPlayerUtils.Raise(hub => hub.InvokeHeroXpChangedEvent());
        }

        FollowGear(hero, other);
        FollowSkills(hero, other);
        player.PlayerIcon = known.PlayerIcon;
        if (hero.Icon == other.Icon)
            return;
        int previous = hero.Icon;
        hero.Icon = other.Icon;
        SharedPlayerUtils.Raise(hub => hub.InvokeHeroEvent(new HeroIconEventArgs(hero, previous)));
    }

    private static void FollowGear(Hero hero, Hero known)
    {
        if (hero.equipped.Select(Describe).SequenceEqual(known.equipped.Select(Describe)))
            return;
        // Works on a copy of the list, as unequipping may change the list itself.
        hero.equipped.ToList().ForEach(hero.UnequipItem);
        known.equipped.ForEach(hero.EquipItem);
        SharedPlayerUtils.Raise(hub => hub.InvokeHeroEquipEvent(new HeroEquipEventArgs(hero, null, null, HeroEquipEventType.Unequip)));

        static (string, int) Describe(Item gear) => (gear.subtype, gear.Level);
    }

    private static void FollowSkills(Hero hero, Hero known)
    {
        // Sorted on both sides, so the same skills in another order count as equal; gear is
        // compared in its order.
        if (hero.skills.Select(Describe).Order().SequenceEqual(known.skills.Select(Describe).Order()))
            return;
        hero.skills.Clear();
        hero.skills.AddRange(known.skills);
        SharedPlayerUtils.Raise(hub => hub.InvokeHeroSkillEvent(new HeroSkillEventArgs(null, HeroSkillEventType.HeroSkillsReset)));

        static (string, int) Describe(HeroSkill skill) => (skill.subtype, skill.Level);
    }
}
