/*
 * Registers in its constructor how five kinds of progress news are shown: hero, research,
 * structure and VIP levels, and finished production. The callbacks given to Tell are only stored
 * then; they run when the base class's Create finds the builder by the entry's source and fills a
 * new row. Four kinds have fixed language keys, while production chooses its texts by queue type
 * through two tables.
 */
using static Solvane.GameModel.Notifications.NotificationSource;

namespace Solvane.Game.Inbox;

/// <summary>What has grown or been finished at home.</summary>
internal sealed class ProgressRows : NotificationRows
{
    private const string SkillWindow = nameof(HeroSkillPanel);

    /// <summary>
    /// A queue type must be in both tables, since TellProduction looks the same value up in each
    /// and expects no null.
    /// </summary>
    private static readonly TextKeys<ProductionQueueType> queueTitles = new()
    {
        { ProductionQueueType.Infantry, "notification_training_complete_title" },
        { [ProductionQueueType.Vehicle, ProductionQueueType.Specialized], "notification_production_complete_title" },
        { ProductionQueueType.Defense, "notification_construction_complete_title" },
        { ProductionQueueType.Hospital, "notification_healing_complete_title" },
    };

    private static readonly TextKeys<ProductionQueueType> queueSentences = new()
    {
        { ProductionQueueType.Infantry, "notification_training_complete_info" },
        { [ProductionQueueType.Vehicle, ProductionQueueType.Specialized], "notification_production_complete_info" },
        { ProductionQueueType.Defense, "notification_construction_complete_info" },
        { ProductionQueueType.Hospital, "notification_healing_complete_info" },
    };

    public ProgressRows()
    {
        // The words go into the sentence in list order, here name, then level; ShowHero runs after
        // icon and texts are set.
        Tell<HeroLevelupProgressNotification>(
            HeroLevelup, "icon_hero", "notification_hero_levelup_title", "notification_hero_levelup",
            one => [HeroContext.GetName(one.heroName), one.level], ShowHero);
        Tell<ResearchLevelupProgressNotification>(
            ResearchLevelup, "icon_research", "notification_research_levelup_title", "notification_research_levelup",
            one => [LanguageContextHelper.GetResearchNameFromMold(one.researchSubtype), one.level],
            (row, one) => row.ShowPicture(SpriteUtils.GetResearchSpriteName(EnumUtils.GetResearchType(one.researchSubtype))));
        Tell<StructureLevelupProgressNotification>(
            StructureLevelup, "icon_upgrade", "notification_structure_levelup_title", "notification_structure_levelup",
            one => [LanguageContextHelper.GetStructureNameFromMold(one.structureSubtype), one.level],
            (row, one) => row.ShowPicture(EnumUtils.GetBuildingSpriteName(StructureTypeConverter.Get(one.structureSubtype))));
        Tell<VipLevelupProgressNotification>(
            VipLevelup, "icon_vip", "notification_vip_levelup_title", "notification_vip_levelup", one => [one.level]);
        // Title and sentence depend on the queue, so this takes the overload that computes them
        // per entry.
        Tell<ProductionCompleteProgressNotification>(ProductionComplete, TellProduction,
            (row, one) => row.ShowPicture(EnumUtils.GetTroopSpriteName(one.lastUnitSubtype)));
    }

    private static (string Icon, string Title, string Info) TellProduction(ProductionCompleteProgressNotification news)
    {
        // A Vehicle or Specialized queue, for example, gives the "production complete" texts, a
        // Hospital queue the "healing complete" ones. The title is returned as finished text
        // because this overload of Tell does no lookup of its own.
        ProductionQueueType queue = ProductionQueueTypeConverter.Get(news.productionQueueSubtype);
        string? unit = LanguageContextHelper.GetUnitNameFromMold(news.lastUnitSubtype);
        return (UnitUtils.GetProductionSpriteName(queue), queueTitles.Text(queue)!, InboxTexts.Sentence(queueSentences.Key(queue)!, unit));
    }

    private static void ShowHero(ComponentPanelBasicNotification row, HeroLevelupProgressNotification news)
    {
        row.ShowHero(news.heroIcon);
        // The points are counted when the row is filled, for the current hero. Without a hero the
        // comparison is null > 0, hence false, just as with 0 points. The last argument gives the
        // reason: an obstacle if there is one, otherwise the lack of points.
        row.Offer(
            LanguageContext.GetText("notification_hero_assign_points"),
            () => ActivityManager.Show(UIController.Window(SkillWindow)!, false),
            Player.GetCurrentHero()?.GetAvailableGeneralSkillPoints() > 0,
            HeroContext.Obstacle ?? LanguageContext.GetText("hero_skill_no_points"));
    }
}
