namespace Solvane.GameModel.Data;

/// <content>What the player's army, buildings and research are worth.</content>
public partial class Player
{
    public readonly PowerBuffer powerBuffer = new();

    /// <summary>The power as the server told it.</summary>
    [From("_network_power")] public long NetworkPower { get; set; }

    public long Power { get; private set; }

    /// <summary>Only the signed-in player's power is counted here; the server tells the others'.</summary>
    public long GetPower() => Power != 0 ? Power : NetworkPower;

    public void AddPower(long add, bool contributeToChallenge, PowerChangeSource source)
    {
        if (add == 0)
            return;
        if (add < 0)
        {
            LogUtils.LogWarning($"Ignored add {add} power to the player.");
            return;
        }
        Power += add;
        if (contributeToChallenge)
            AddChallengePoints(ChallengePoint.GainPower, add);
        powerBuffer.Adjust(add, Power, source);
    }

    public void SubtractPower(long subtract, PowerChangeSource source)
    {
        if (subtract == 0)
            return;
        if (subtract < 0)
        {
            LogUtils.LogWarning($"Ignored subtract {subtract} power to the player.");
            return;
        }
        Power -= subtract;
        powerBuffer.Adjust(-subtract, Power, source);
    }

    public void SetPower(long power, PowerChangeSource source)
    {
        powerBuffer.Set(power, source);
        Power = power;
    }
}
