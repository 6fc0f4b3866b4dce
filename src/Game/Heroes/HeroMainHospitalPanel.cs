namespace Solvane.Game.Heroes;

/// <summary>A fallen hero: how long until it is back.</summary>
[LanguageKeys]
public sealed class HeroMainHospitalPanel : Component
{
    private const string Calculating = "calculating_text";

    [Wired] private Slider revivalTimeSlider = null!;
    [Wired] private Label revivalTimer = null!;

    private readonly Countdown countdown;

    public HeroMainHospitalPanel() => countdown = new Countdown(this, "RefreshRevivalTimer")
    {
        // The server has yet to bring the hero back.
        Format = left => left < 0 ? LanguageContext.GetText(Calculating) : TimeUtils.GetTimeDurationText(left),
    };

    public void Init(Hero hero) =>
        countdown.Start(() => hero.ReturnTime - TimerManager.GetServerTimeSeconds(), hero.CalculateReviveSeconds,
            revivalTimer, revivalTimeSlider);
}
