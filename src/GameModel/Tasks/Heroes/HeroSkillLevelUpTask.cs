/*
 * Puts skill points into a hero's skill, and teaches the hero the skill first when it is new.
 * OnExecute calls LearnSkill if no skill was passed in, then raises the level by the whole
 * quantity. The server is told the skill's subtype and the quantity. Listeners hear of the new
 * level only from OnRequestReceived, when the answer has come.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Spends skill points of the hero.</summary>
public sealed class HeroSkillLevelUpTask : BaseTask
{
    private readonly Hero? hero;
    private readonly string? heroSkillSubtype;
    private readonly int quantity;
    /// <summary>
    /// Null for a skill that is still to be learnt; LearnSkill fills it in, and OnRequestReceived
    /// reads it again for the event.
    /// </summary>
    private HeroSkill? heroSkill;

    /// <param name="hero">Who learns.</param>
    /// <param name="heroSkill">The skill; null for one that the hero does not have yet.</param>
    /// <param name="heroSkillSubtype">The skill's name.</param>
    /// <param name="quantity">How many points are spent.</param>
    public HeroSkillLevelUpTask(Hero? hero, HeroSkill? heroSkill, string? heroSkillSubtype, int quantity)
    {
        // Zero or less throws before the task exists, so the other methods can count on at least
        // 1.
        if (quantity < 1)
            throw new FormatException("Quantity was less or equal to zero!");
        (this.hero, this.heroSkill, this.heroSkillSubtype, this.quantity) = (hero, heroSkill, heroSkillSubtype, quantity);
    }

    public HeroSkillLevelUpTask(Hero? hero, HeroSkill heroSkill, int quantity)
        : this(hero, heroSkill, heroSkill.subtype, quantity)
    {
    }

    public override bool Validate() => Player.GetCurrentPlayer() != null && hero != null && heroSkillSubtype != null && !hero.IsAway();

    protected override bool OnExecute()
    {
        // The order matters: LearnSkill runs only when no skill was given, so a known one is not
        // added a second time.
        if (Player.GetCurrentPlayer() == null || (heroSkill == null && !LearnSkill()))
            return false;
        heroSkill!.LevelUp(quantity);
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Hero(WireWords.SpendSkillPoints)
        .Uid(WireWords.HeroUid, hero!.UniqueIdObject)
        .Add(WireWords.HeroSkillSubtype, heroSkillSubtype)
        .Add(WireWords.Quantity, quantity)
        .Build();

    /// <summary>
    /// A skill without a category raises no event, though its level has gone up all the same.
    /// </summary>
    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (heroSkill?.Category is not { } category)
            return;
        SharedPlayerUtils.Raise(hub => hub.InvokeHeroEvent(
            new HeroSkillLevelEventArgs(hero!, HeroSkillCategoryTypeConverter.Get(category.subtype), heroSkill.subtype, quantity)));
    }

    private bool LearnSkill()
    {
        // An unknown subtype ends in null, and OnExecute then gives up before it raises any level.
        heroSkill = (HeroSkill?)MoldManager.Get()?.FindMold<HeroSkillMold>(heroSkillSubtype!);
        if (heroSkill == null)
        {
            LogUtils.LogError("Hero skill mold not found.");
            return false;
        }

        // Added before OnExecute levels it, so that the points go into a skill which the hero
        // already has.
        hero!.skills.Add(heroSkill);
        return true;
    }
}
