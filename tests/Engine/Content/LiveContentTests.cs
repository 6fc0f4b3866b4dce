/*
 * Follows a saved template into a running scene. A page with two toggles and an included label is
 * loaded, the second toggle is chosen, and Sign.xml is then saved twice: first broken, which must
 * leave the old page standing, then whole, which must show the new text and keep the choice.
 */
namespace Solvane.Engine.Tests.Content;

public sealed class LiveContentTests
{
    /// <summary>
    /// The file itself turns the first toggle on, so a reload that forgot the player's choice would
    /// show the first one on again.
    /// </summary>
    private const string Tabs = """
        <Scene><Object name="tabs" add="ToggleGroup">
          <Toggle name="first" group="#tabs" isOn="true"/><Toggle name="second" group="#tabs"/>
        </Object><Include file="Sign"/></Scene>
        """;

    [Fact]
    public void A_saved_file_shows_at_once_and_what_was_chosen_stays()
    {
        using var content = new TestContent(
            ("scenes/scenes.xml", """<Scenes><Scene name="Page"/></Scenes>"""),
            ("scenes/Page.xml", Tabs),
            ("templates/Sign.xml", """<Label name="sign">old</Label>"""));
        using var host = HeadlessHost.Start(content: content.Folder);
        LiveContent.Start();
        Scenes.Load("Page");
        host.Run(0.1f);
        // From here on the state differs from what the file says, which is what the last
        // comparison relies on.
        host.Find("second").Get<Toggle>()!.IsOn = true;

        // The text breaks off on its first line, hence the "(1," in the expected error.
        content.Write("templates/Sign.xml", "<Label name=");
        host.Until(() => host.Errors.Count > 0);
        Assert.Contains("Sign.xml(1,", Assert.Single(host.Errors), StringComparison.Ordinal);
        Assert.Equal("old", host.Find("sign").Get<Label>()!.Text);

        // A window opens what belongs to a tab only when somebody touches it.
        var touched = new List<string>();
        // Listening begins only after the choice above, so a "second" in the list comes from the
        // reload. The event is static and is let go again below, so that it does not keep calling
        // into a finished test.
        Selectable.Used += Note;
        content.Write("templates/Sign.xml", """<Label name="sign">new</Label>""");
        host.Until(() => host.Find("sign").Get<Label>()!.Text == "new");
        host.Run(0.1f);
        Selectable.Used -= Note;
        Assert.Contains("second", touched);
        Assert.Equal((false, true), (host.Find("first").Get<Toggle>()!.IsOn, host.Find("second").Get<Toggle>()!.IsOn));
        // Still the one error of the broken save; the good one added none.
        Assert.Single(host.Errors);

        void Note(Selectable one) => touched.Add(one.Object.Name);
    }
}
