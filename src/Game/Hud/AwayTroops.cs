namespace Solvane.Game.Hud;

/// <summary>Troops of the player that are away: in a march, or with a rally that still gathers.</summary>
public sealed record AwayTroops(March? March, Rally? Rally)
{
    public long SecondsLeft => March?.GetStageTimeRemaining() ?? Rally!.GetTimeRemaining();

    public long Duration => March is { } march
        ? march.StageCompleteTime - march.StageStartTime
        : Rally!.GetSituationRoom()?.RallyDuration ?? 0;

    public MarchIntent Intent => March?.Intent ?? MarchIntent.Rally;

    /// <summary>Where they are going, or else what they do.</summary>
    public string Name
    {
        get
        {
            if (March is not { } march)
                return Rally!.GetSituationRoom() is { } room ? MarchStageTexts.GetTarget(room) : "";
            (string stage, string target) = (MarchStageTexts.Of(march), MarchStageTexts.GetTarget(march));
            // There is room for one of them. At the target a raid has no word for the moment before its battle.
            return target.Length > 0 && (stage.Length == 0 || march.Stage == MarchStage.Marching) ? target : stage;
        }
    }

    /// <summary>All troops whose waiting has an end that can be told, the next one first.</summary>
    public static List<AwayTroops> GetAll() =>
    [
        .. (Player.GetCurrentPlayer()?.marches ?? []).Select(march => new AwayTroops(march, null))
            .Concat(RallyUtils.GetJoined().Select(rally => new AwayTroops(rally.GetMarch(), rally)))
            // The list of rallies tells of a battle when it is over.
            .Where(one => one.SecondsLeft > 0 || one is { March.Stage: not MarchStage.Returning, Rally: not null })
            .OrderBy(one => one.SecondsLeft),
    ];
}
