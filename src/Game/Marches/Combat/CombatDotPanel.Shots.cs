/*
 * Draws and sounds the shooting on the battlefield. Gunfire is mere show: four routines fire
 * bursts between random members of both sides until the shared flag doGunfire is cleared, and no
 * bullet fells anyone. Missiles and lasers carry out a Shot whose shooter and target were picked
 * beforehand, and end in Hit, which shows the explosion and lets the target fall. Colours and
 * explosions come from each side's Look, which CombatDots.Advance sets, so both sides must have
 * advanced before anything is fired.
 */
namespace Solvane.Game.Marches;

public sealed partial class CombatDotPanel
{
    private const float BulletVolume = 0.6f;
    private const float MissileVolume = 0.7f;
    private const float ExplosionVolume = 1.3f;
    private const float LaserVolume = 0.7f;
    private const float BulletDuration = 0.3f;
    private const float BulletDelay = 0.12f;
    private const float BulletPauseDuration = 0.5f;
    private const int BulletMin = 3;
    private const int BulletMax = 10;
    private const float MissileDuration = 1;
    private const float DestroyMuzzleFlashTime = 0.3f;

    /// <summary>
    /// Gunfire steps through a list in order and PlayAny draws from one at random; both need at
    /// least one entry.
    /// </summary>
    private static readonly string[] soundsGunA = ["ui_combat_gun_a_1", "ui_combat_gun_a_2", "ui_combat_gun_a_3", "ui_combat_gun_a_4"];
    private static readonly string[] soundsGunB = ["ui_combat_gun_b_1", "ui_combat_gun_b_2", "ui_combat_gun_b_3"];
    private static readonly string[] soundsGunC = ["ui_combat_gun_c_1"];
    private static readonly string[] soundsMissiles = ["ui_combat_missile_launch_1", "ui_combat_missile_launch_2"];
    private static readonly string[] soundsLasers = ["ui_combat_laser_1"];
    private static readonly string[] soundsLaserShots = ["ui_combat_lasershot_1"];

    [Wired] private UIRect effects = null!;
    [Wired] private CombatMissile bulletTemplate = null!;
    [Wired] private CombatMissile missileTemplate = null!;
    [Wired] private CombatLaser laserTemplate = null!;
    [Wired] private Image muzzleFlashTemplate = null!;
    [Wired] private CombatRetreat retreatEffectTemplate = null!;

    /// <summary>Both sides shoot, until that is stopped or nobody is left to be shot at.</summary>
    public void StartGunfireRoutine(float delay)
    {
        // Set before the routines start, as each leaves its loop as soon as it finds this false.
        doGunfire = true;
        StartRoutine(Gunfire(attackers, defenders, soundsGunA, delay));
        StartRoutine(Gunfire(attackers, defenders, soundsGunB, delay));
        StartRoutine(Gunfire(defenders, attackers, soundsGunA, delay));
        StartRoutine(Gunfire(defenders, attackers, soundsGunC, delay));
    }

    /// <summary>
    /// The flag is read only between bursts, so a burst that has begun is still fired to its end.
    /// </summary>
    public void StopGunfireRoutine() => doGunfire = false;

    /// <summary>
    /// The upper bound of Chance.Int is exclusive, so each index drawn fits the list.
    /// </summary>
    private static void PlayAny(string[] sounds, float volume) => Play(sounds[Chance.Int(0, sounds.Length)], volume);

    /// <summary>
    /// Without a sound manager nothing is played, and the sound is not even looked up.
    /// </summary>
    private static void Play(string sound, float volume) =>
        SoundManager.instance?.PlaySingleCombatSFX(ResourceManager.GetSoundFXResource(sound), volume);

    private IEnumerator<Wait> Gunfire(CombatDots shooters, CombatDots targets, string[] sounds, float delay)
    {
        yield return Wait.Seconds(delay);
        CombatLook look = shooters.Look;
        // Replaces whichever gun sounds the caller chose, so both routines of an alien side sound
        // alike.
        if (look.IsAlien)
            sounds = soundsLaserShots;
        while (doGunfire)
        {
            // A side is out of targets only when it has no dot, hero or city left. Clearing the
            // shared flag then ends the other three routines too, each after its current burst.
            if (shooters.PickAny() is not { } shooter || targets.PickAny() is not { } target)
            {
                doGunfire = false;
                yield break;
            }

            (Vector2 from, Vector2 to) = (PlaceOf(shooter), PlaceOf(target));
            // The limit is drawn anew before each bullet, from 3 to 9. The first three bullets are
            // therefore certain; the fourth (i = 3) needs a draw above 3, the ninth (i = 8) a draw
            // of 9, and a tenth cannot come.
            for (int i = 0; i < Chance.Int(BulletMin, BulletMax); i++)
            {
                SceneObject.Clone(bulletTemplate, effects).Fly(from, to, BulletDuration, look.Colour);
                Flash(from, to, look);
                Play(sounds[i % sounds.Length], BulletVolume);
                yield return Wait.Seconds(BulletDelay);
            }

            // A burst of 5 bullets takes 5 × 0.12 = 0.6 seconds, so with this pause the next
            // begins after 1.1.
            yield return Wait.Seconds(BulletPauseDuration);
        }
    }

    private void Shoot(Shot shot, bool isMissile, float delay) => StartRoutine(isMissile ? Missile(shot, delay) : Laser(shot, delay));

    private IEnumerator<Wait> Missile(Shot shot, float delay)
    {
        yield return Wait.Seconds(delay);
        (Vector2 from, Vector2 to) = (PlaceOf(shot.Shooter), PlaceOf(shot.Target));
        CombatLook look = GetShooters(shot).Look;
        SceneObject.Clone(missileTemplate, effects).Fly(from, to, MissileDuration, look.Colour);
        Flash(from, to, look);
        if (shot.IsHeard)
            PlayAny(soundsMissiles, MissileVolume);
        // Waits out the flight, so that the target falls when the missile arrives: with a delay of
        // 0.45 that is 1.45 seconds after the loss was reported.
        yield return Wait.Seconds(MissileDuration);
        Hit(shot, to);
    }

    private IEnumerator<Wait> Laser(Shot shot, float delay)
    {
        (Vector2 from, Vector2 to) = (PlaceOf(shot.Shooter), PlaceOf(shot.Target));
        // The places were read before this wait, whereas Missile reads them after it; a dot that
        // moves meanwhile does not shift the beam.
        yield return Wait.Seconds(delay);
        SceneObject.Clone(laserTemplate, effects).Shine(from, to, GetShooters(shot).Look.Colour);
        if (shot.IsHeard)
            PlayAny(soundsLasers, LaserVolume);
        // The target is hit only after the beam has grown and shone for its full time.
        yield return Wait.Seconds(CombatLaser.LaserGrowDuration + CombatLaser.LaserDuration);
        Hit(shot, to);
    }

    private void Hit(Shot shot, Vector2 place)
    {
        // False for a hero who is only hurt or a city that still stands: they get the explosion
        // but stay visible.
        if (shot.DoesFall)
            CombatDots.Fall(shot.Target);
        // The explosion is that of the side that is hit, while the colour of the shot is that of
        // the shooters.
        CombatExplosion explosion = SceneObject.Clone((shot.IsAtAttacker ? attackers : defenders).Look.Explosion, effects);
        explosion.UIRect!.AnchoredPosition = place;
        explosion.Transform.LocalAngles = new Vector3(0, 0, Chance.Range(0, 360));
        // Each clone is removed once its animation has played through, or they would pile up in
        // effects.
        SceneObject.Destroy(explosion.Object, explosion.explosionAnimator.Current.Length);
        if (shot.IsHeard)
            PlayAny(SoundUtils.WorldExplosions, ExplosionVolume);
    }

    private void Flash(Vector2 from, Vector2 to, CombatLook look)
    {
        Image flash = SceneObject.Clone(muzzleFlashTemplate, effects);
        flash.UIRect!.AnchoredPosition = from;
        // Turns the flash towards the target: from (0, 0) to (100, 100) gives 45 degrees, and a
        // target straight to the right gives 0.
        flash.Transform.LocalAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(to.Y - from.Y, to.X - from.X)));
        // The colour brings its own alpha, so it is set before the fade begins.
        flash.Colour = look.Colour;
        flash.AlphaTo(0, DestroyMuzzleFlashTime);
        SceneObject.Destroy(flash.Object, DestroyMuzzleFlashTime);
    }

    /// <summary>
    /// The shot names the side that is hit, so the shooters are the opposite one.
    /// </summary>
    private CombatDots GetShooters(Shot shot) => shot.IsAtAttacker ? defenders : attackers;

    /// <summary>The place of a picture on the field. All of them are placed from its middle.</summary>
    private static Vector2 PlaceOf(Image one) => one.UIRect!.AnchoredPosition;

    /// <param name="Shooter">Who shoots.</param>
    /// <param name="Target">Who is hit.</param>
    /// <param name="IsAtAttacker">Whose side that is.</param>
    /// <param name="DoesFall">Whether the target is gone afterwards.</param>
    /// <param name="IsHeard">Of many shots at once only the first make sounds.</param>
    private sealed record Shot(Image Shooter, Image Target, bool IsAtAttacker, bool DoesFall, bool IsHeard);
}
