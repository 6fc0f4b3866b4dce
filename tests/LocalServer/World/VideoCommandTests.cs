/*
 * Watches videos for different placements and claims what they pay for, with IsDoneAsync telling
 * whether a command succeeded. What a video has earned is kept with the player until it is
 * claimed, so the order of the calls decides each result.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>A video pays once, and only for what it was watched for.</summary>
public sealed class VideoCommandTests : MarchWorld
{
    [Fact]
    public async Task A_trial_pays_double_after_a_video()
    {
        await CallAsync(Mira, "/player/load");
        // There is nothing to double yet, so this one has paid a prize of its own.
        Assert.True(await IsDoneAsync("/video/watched?placement=DailyTrialDoubler"));
        (string trial, string next, long shards) = Read(Mira, player =>
        {
            // Two trials are completed, one to be doubled and one to show that the same video does
            // not serve twice.
            Trial[] done = [.. player.GetDailyTrials().Take(2)];
            Array.ForEach(done, one => one.AddProgress((int)one.MaxProgress));
            return (done[0].subtype, done[1].subtype, player.CurrencySet.Quantity("currency1"));
        });
        // The earlier video was already paid with its own prize, so it doubles nothing now.
        Assert.False(await IsDoneAsync($"/player/claim_daily_trial?trial_subtype={trial}&double=1"));
        Assert.True(await IsDoneAsync("/video/watched?placement=DailyRewardDoubler"));
        // A video for another placement does not count either.
        Assert.False(await IsDoneAsync($"/player/claim_daily_trial?trial_subtype={trial}&double=1"));
        Assert.True(await IsDoneAsync("/video/watched?placement=DailyTrialDoubler"));
        Assert.True(await IsDoneAsync($"/player/claim_daily_trial?trial_subtype={trial}&double=1"));
        // The trial's shards, doubled. Refused claims before it have paid nothing.
        Assert.Equal(shards + 100, Read(Mira, player => player.CurrencySet.Quantity("currency1")));
        // The video is used up by the first trial.
        Assert.False(await IsDoneAsync($"/player/claim_daily_trial?trial_subtype={next}&double=1"));
    }

    [Fact]
    public async Task A_day_has_its_limit()
    {
        Assert.False(await IsDoneAsync("/video/watched?placement=Nothing"));
        int paid = 0;
        // The bound of 100 ends the loop if the limit should ever be lost.
        while (paid < 100 && await IsDoneAsync("/video/watched?placement=HUD"))
            paid++;
        Assert.Equal(20, paid);
        Wait(minutes: 24 * 60);
        Assert.True(await IsDoneAsync("/video/watched?placement=HUD"));
    }

    private async Task<bool> IsDoneAsync(string command) => (string)(await CallAsync(Mira, command))["type"] == "success";
}
