namespace Solvane.LocalServer.Commands;

/// <summary>The player has done one more step of a tutorial.</summary>
public sealed class PlayerStepUpTutorial : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.StepUpTutorial;

    protected override ServerReply Handle(CommandCall call, Player player) =>
        Do(new TutorialTask(call.Parameters.Text(WireWords.TutorialSubtype)));
}

/// <summary>The player has finished a tutorial, or skipped the rest of it.</summary>
public sealed class PlayerCompleteTutorial : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.CompleteTutorial;

    protected override ServerReply Handle(CommandCall call, Player player) =>
        Do(new CompleteTutorialTask(call.Parameters.Text(WireWords.TutorialSubtype)));
}
