using Solvane.Game.Gallery;
using Solvane.Game.Inbox;

namespace Solvane.Game.Tests.Inbox;

/// <summary>Each kind of entry, as its row tells it.</summary>
public sealed class NotificationRowTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();
    private readonly UIRect list;

    public NotificationRowTests() => list = (UIRect)new SceneObject("list", CoreCanvasScene.Current!.GetLayerTransform(SceneCanvasGroupLayer.Window)).Transform;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_kind_of_entry_has_a_row_whose_texts_are_whole()
    {
        var parser = new NotificationParser();
        var told = new HashSet<(NotificationType, NotificationSource)>();
        foreach (Notification record in SampleInbox.Read(game.Player))
        {
            BaseNotification entry = parser.Create(record);
            told.Add((entry.NotificationType, entry.source));
            NotificationRow? row = NotificationComponentFactory.CreateNotificationUI(entry, list);
            Assert.True(row != null, $"{record.subtype} {entry.source} has no row: {string.Join('\n', game.Errors)}");
            var labels = new List<Label>();
            row.Object.GetAll(labels);
            foreach (Label label in labels)
                Assert.False(string.IsNullOrWhiteSpace(label.Text) || label.Text.Contains('{'), $"{label.Object.Name} of {record.subtype} {entry.source}: '{label.Text}'");
        }

        var known = Enum.GetValues<NotificationType>().SelectMany(type => NotificationComponentFactory.GetRows(type).Sources.Select(source => (type, source)));
        Assert.Empty(known.Except(told));
        Assert.Empty(game.Errors);
    }
}
