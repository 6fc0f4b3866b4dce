namespace Solvane.GameModel.Rules;

/// <summary>Mends the player's cities.</summary>
public sealed class CityHealthRegenerator : HealthRegenerator<City>
{
    protected override int CooldownSeconds => City.GetCityRegenCooldownSeconds();

    public void Init(Player? player)
    {
        if (player?.Controller == null)
        {
            LogUtils.LogError("Player not present when attempting to initialise city health generator");
            return;
        }
        CorePlayerEvents.Get()?.CityEvent.Add(OnCityEvent);
        player.cities.ForEach(Add);
    }

    private void OnCityEvent(object? sender, CityEventArgs args)
    {
        if (args.EventType is CityEventType.DemolishComplete or CityEventType.DestroyedOutpost)
            Remove(city => city == args.City);
        else
            // Not only fights do damage: a landmark is in ruins when a home moves there.
            Add(args.City);
    }
}
