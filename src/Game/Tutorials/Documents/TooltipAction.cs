using Solvane.ClientCore.Tutorials;
using Solvane.GameModel.Tutorials;

namespace Solvane.Game.Tutorials;

/// <summary>Explains a part of the open window. The next tap goes on.</summary>
public sealed class TooltipAction(ClientTutorial tutorial, ClientTutorialMoldSubstep step) : GuidedAction(tutorial, step)
{
    private readonly TutorialTooltipSubstepClient explained = (TutorialTooltipSubstepClient)step.clientData;

    protected override bool Show()
    {
        if (FindInWindow(explained.tooltip_target) is not { } target || Guide is not { } guide)
            return false;
        guide.SayText(Read(explained.message));
        guide.ShowOverlayOn(target, Complete);
        guide.ArrangeOverlay(explained.show_indicator, explained.position_tooltip);
        return true;
    }
}
