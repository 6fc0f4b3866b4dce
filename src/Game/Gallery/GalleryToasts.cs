namespace Solvane.Game.Gallery;

/// <summary>A button for each kind of toast.</summary>
public sealed class GalleryToasts : Component
{
    [Wired] private UIRect buttons = null!;
    [Wired] private Button buttonTemplate = null!;

    protected override void HandleCreated()
    {
        SampleTexts.Load();
        foreach (ToastStyle style in Enum.GetValues<ToastStyle>())
            Add(style.ToString(), () => GenericToastPanel.ShowToast("Rally set", "Your allies have 30 minutes to join.", style));
        Add("Long text", () => GenericToastPanel.ShowToast(
            "Troops are waiting for you", "The hangar is full, so the last two squads stay at the outpost until there is room for them again."));
        Add("Five at once", ShowFive);
    }

    protected override void HandleFrame() => MessageHandler.Instance().ProcessQueue();

    private static void ShowFive()
    {
        for (int number = 1; number <= 5; number++)
            GenericToastPanel.ShowToast($"Notice {number} of 5", "The next one follows by itself.");
    }

    private void Add(string name, Action show)
    {
        Button button = SceneObject.Clone(buttonTemplate, buttons);
        button.Object.Name = name;
        button.Object.GetInChildren<Label>()!.Text = name;
        button.Clicked.Add(show);
    }
}
