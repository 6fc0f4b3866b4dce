namespace Solvane.LocalServer.World;

/// <summary>Lets neighbours answer whoever has done something to them: with a letter, and for an attack with one of their own.</summary>
internal static class NeighbourAnswers
{
    private const string Anger = "anger";
    private const string Thanks = "thanks";

    /// <summary>What they write about it.</summary>
    private static readonly Dictionary<NotificationSource, string> topics = new()
    {
        [NotificationSource.Attacked] = Anger,
        [NotificationSource.CityNuked] = Anger,
        [NotificationSource.MarchNuked] = Anger,
        [NotificationSource.ReceivedDelivery] = Thanks,
        [NotificationSource.ReceivedAssist] = Thanks,
    };

    /// <summary>Somebody who is visited has been told what another one has done.</summary>
    public static void Hear(StoreChange store, GameDesign design, Player neighbour, NotificationSource deed, long player)
    {
        if (!Neighbours.IsNeighbour(neighbour.UniqueId) || Neighbours.IsNeighbour(player) || !topics.TryGetValue(deed, out string? topic))
            return;
        SmallTalk.Write(store, design, neighbour, player, topic);
        if (topic == Anger)
            Raiders.Provoke(store, player, neighbour.UniqueId);
    }
}
