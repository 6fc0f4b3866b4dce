/*
 * Gathers the player's progress: contributions, chapters, counters, trials, missions and
 * objectives. The readonly lists start empty and are never null. The battle chapters, temporary
 * objectives, challenges and battle passes may be null, so check them before use.
 */
namespace Solvane.ClientCore.Data;

public partial class Player
{
    [From("challenge_contrib")] public readonly List<ChallengeContrib> challengeContrib = [];
    [From("battle_pass_contrib")] public readonly List<BattlePassContrib> battlePassContrib = [];
    [From("battle_chapters")] public List<LazyInstance<BattleChapter, BattleChapterMold>>? battleChapters;
    [From("counters")] public readonly List<Counter> counters = [];
    [From("daily_trials")] public readonly List<Trial> dailyTrials = [];
    [From("missions")] public readonly List<Mission> missions = [];
    [From("objectives")] public readonly List<Objective> objectives = [];
    [From("temp_objectives")] public List<Objective>? tempObjectives;
    [From("_challenges")] public PlayerChallenges? NetworkChallenges { get; set; }
    [From("_battle_passes")] public BattlePasses? battlePasses;
}
