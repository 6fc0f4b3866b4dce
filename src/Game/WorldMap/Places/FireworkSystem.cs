/*
 * Runs a routine that sends up the same rockets in each volley, at random places and in random
 * directions, and leaves their flight and burst to Firework.
 */
namespace Solvane.Game.WorldMap;

/// <summary>Launches its rockets, volley after volley, from around its place.</summary>
public sealed class FireworkSystem : Component
{
    private const float RocketSpeed = 65;
    private const float RocketSeconds = 0.9f;

    [Wired] private List<Firework> fireworks = [];
    [Wired] private float resetTime = 2.2f;

    public void PerformVolleys(int numberOfVolleys, float volleyDuration) => StartRoutine(Fire(numberOfVolleys, volleyDuration));

    private IEnumerator<Wait> Fire(int volleys, float seconds)
    {
        for (int volley = 0; volley < volleys; volley++)
        {
            foreach (Firework rocket in fireworks)
            {
                Vector3 place = Transform.Position + new Vector3(Chance.Range(-40, 40), 0, Chance.Range(-30, 30));
                rocket.Begin(place, RocketSpeed, RocketSeconds, new Vector3(Chance.Range(-0.75f, 0.75f), 1, Chance.Range(0.6f, 1.6f)));
                yield return Wait.Seconds(seconds / fireworks.Count);
            }

            // A rocket is out 0.9 + 1.3 = 2.2 seconds after its start, so with the preset pause it
            // is free again before the next volley.
            yield return Wait.Seconds(resetTime);
        }
    }
}
