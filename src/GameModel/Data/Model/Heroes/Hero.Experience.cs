namespace Solvane.GameModel.Data;

/// <content>What a hero gains with time and battles.</content>
public partial class Hero
{
    /// <summary>The player's bonus for experience.</summary>
    public const string XpModifier = "hero_xp_modifier";

    /// <summary>The experience that the player's bonuses make of this much.</summary>
    public static long ApplyXpModifier(Player player, long xp) => ApplyXpModifier(player.GetStatValue(XpModifier), xp);

    public static long ApplyXpModifier(double modifier, long xp) => xp + GameMath.Floor(modifier * xp);

    public static int GetHeroEnergyRegenRate() => (int)(Player.GetCurrentPlayer()?.GetStatValue("hero_energy_regen") ?? 0);

    /// <summary>The highest level whose experience is reached.</summary>
    public int CalculateLevel() => levels.HighestLevel(level => level?.XpRequired <= Xp);

    public void AdjustXp(long delta)
    {
        SetXp(Xp + delta);
        Player.GetCurrentPlayer()?.AdjustCounter("hero_xp_earned", delta);
    }

    public void SetXp(long value)
    {
        Xp = value;
        UpdateLevel();
    }

    /// <summary>For a hero that is rebuilt from a report: nobody is told, nothing is granted.</summary>
    public void SetXpWithoutLevelUp(long value)
    {
        Xp = value;
        Level = CalculateLevel();
    }

    public int GetEnergy() => Energy;

    public int GetMaxEnergy() => (int)(Player.GetCurrentPlayer()?.GetStatValue("hero_max_energy") ?? 0);

    /// <summary>Energy above the maximum, as from items, is left alone.</summary>
    public void RegenerateEnergy(int numOfMinutes)
    {
        int most = GetMaxEnergy();
        if (Energy < most)
            SetEnergy(Math.Min(most, Energy + (numOfMinutes * GetHeroEnergyRegenRate())));
    }

    public void SetEnergy(int value)
    {
        if (value == Energy)
            return;
        Energy = value;
        if (Energy < 0)
            LogUtils.LogError("Hero energy went negative");
        SharedPlayerUtils.Raise(hub => hub.InvokeHeroEnergyChangedEvent());
    }

    private void UpdateLevel()
    {
        int before = Level;
        int reached = CalculateLevel();
        long power = GetCurrentPower();
        // Set before the rewards, which may bring experience themselves and lead back here.
        Level = reached;
        if (reached <= before)
            return;
        Player? player = Player.GetCurrentPlayer();
        player?.AdjustCounter("hero_levelups", reached - before);
        player?.AddPower(GetCurrentPower() - power, contributeToChallenge: true, PowerChangeSource.Default);
        for (int level = before + 1; level <= reached; level++)
        {
            if (levels[level]?.Reward is { } reward)
                player?.Controller?.GrantReward(reward, RewardSource.Unknown);
        }
        SharedPlayerUtils.Raise(hub => hub.InvokeHeroEvent(new HeroLevelUpEventArgs(this, before, reached)));
    }
}
