namespace Solvane.GameModel.Tasks;

/// <summary>
/// Tells the local server that a video has been watched to its end. Elsewhere the videos' service would tell the server itself. What comes
/// back is the placement, or null when the server does not pay for it.
/// </summary>
public sealed class VideoWatchedTask(string placement) : QueryTask<string>
{
    protected override NetCommandHaste Haste => NetCommandHaste.Urgent;

    protected override bool AnswersFailure => true;

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Of(WireWords.Video + WireWords.Watched).Add(WireWords.Placement, placement).Build();

    protected override void Read(JsonData? data) => Answer(placement);
}
