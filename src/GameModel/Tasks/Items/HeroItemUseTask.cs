/*
 * Spends one item on the hero and, for two subtypes, first clears one category of its skills.
 * UseItem resets the skills and then takes the item, and the result of TakeItems decides whether
 * OnExecute reports success. OnExecute replaces the base version, so no UseExecuteSuccess item
 * event is raised; listeners learn of a reset through the hero skill event.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Spends an item on the hero as a whole; two of them let its skills be chosen anew.</summary>
public sealed class HeroItemUseTask(string itemSubtype, Hero? hero, ActionType itemAction, ActionLocation location)
    : UseItemTask(itemSubtype, itemAction, location, hero)
{
    public const string championSkillResetSubtype = "hero_skill_reset";
    public const string vanquishSkillResetSubtype = "hero_monster_skill_reset";

    public override bool Validate() => UseHeroGoodsTask.Validate(itemSubtype, 1, hero) == UseItemValidateResult.Valid;

    protected override bool UseItem(Player player)
    {
        // Each subtype clears just its own category: hero_monster_skill_reset gives Vanquish,
        // hero_skill_reset gives General. Any other subtype skips this and goes straight to taking
        // the item.
        if (itemSubtype is championSkillResetSubtype or vanquishSkillResetSubtype)
            ResetSkills(itemSubtype == vanquishSkillResetSubtype ? HeroSkillCategoryType.Vanquish : HeroSkillCategoryType.General);
        return TakeItems(player);
    }

    // The window that resets skills listens to the skills alone.
    protected override bool OnExecute() => Player.GetCurrentPlayer() is { } player && UseItem(player);

    protected override NetCommand CreateNetCommand() => TaskCommand.Hero(WireWords.Item)
        .Uid(WireWords.HeroUid, hero!.UniqueIdObject)
        .Add(WireWords.ItemSubtype, itemSubtype)
        .Build();

    private void ResetSkills(HeroSkillCategoryType category)
    {
        string subtype = HeroSkillCategoryTypeConverter.Get(category);
        // A skill without a category compares as null and therefore stays.
        hero!.skills.RemoveAll(skill => skill.Category?.subtype == subtype);
        if (category == HeroSkillCategoryType.Vanquish)
            SharedPlayerUtils.Raise(hub => hub.InvokeHeroEnergyChangedEvent());
        SharedPlayerUtils.Raise(hub => hub.InvokeHeroSkillEvent(new HeroSkillEventArgs(null, HeroSkillEventType.HeroSkillsReset)));
    }
}
