/*
 * Plays question and answer pairs in an endless routine that begins at a random pair and then goes
 * through them in order. Both arrays are read with the same index, so answerClips needs at least
 * as many entries as questionClips.
 */
namespace Solvane.Game.CityScene;

/// <summary>Questions and answers over a radio, as long as the city is shown.</summary>
public sealed class LookoutRadioChatterController : Component
{
    private const float QuestionWaitTimeMin = 5;
    private const float QuestionWaitTimeMax = 20;
    private const float AnswerWaitTime = 1;

    [Wired] public AudioSource audioSource = null!;
    [Wired] public AudioClip[] questionClips = [];

    /// <summary>One for each question.</summary>
    [Wired] public AudioClip[] answerClips = [];

    protected override void HandleEnabled() => StartRoutine(ChatRoutine());

    private IEnumerator<Wait> ChatRoutine()
    {
        int index = Chance.Int(0, questionClips.Length - 1);
        while (true)
        {
            SoundManager.instance?.PlaySingleSFX(audioSource, questionClips[index]);
            // The wait counts from the start of the clip, so its length is added: a question of 3
            // seconds is answered after 4.
            yield return Wait.Seconds(AnswerWaitTime + questionClips[index].Length);
            SoundManager.instance?.PlaySingleSFX(audioSource, answerClips[index]);
            yield return Wait.Seconds(Chance.Range(QuestionWaitTimeMin, QuestionWaitTimeMax) + answerClips[index].Length);
            index = (index + 1) % questionClips.Length;
        }
    }
}
