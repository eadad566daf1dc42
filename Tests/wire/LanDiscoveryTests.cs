using Engine;

namespace Plumefrolic.Tests;

/// <summary>Each game on this computer plays the part of one on another computer in the house.</summary>
public sealed class LanDiscoveryTests : WorldTest
{
    /// <summary>The names are unique, because other tests on this computer announce themselves, too.</summary>
    static readonly string Larks = $"Larks:{Environment.ProcessId}", Wrens = $"Wrens:{Environment.ProcessId}",
        Finches = $"Finches:{Environment.ProcessId}";

    readonly List<string> arrivals = [], departures = [];

    [Fact]
    public void A_neighbour_is_announced_once_and_missed_when_silent()
    {
        using var larks = new LanDiscovery(Larks);
        using (var wrens = new LanDiscovery(Wrens))
        {
            Assert.True(UpdateUntil(larks, arrivals, () => arrivals.Contains(Wrens), AnnounceWrens));
            Loop.Step(10f); // as if a player dragged the window of Larks
            using var finches = new LanDiscovery(Finches);
            List<string> others = [];
            Assert.True(UpdateUntil(finches, others, () => others.Contains(Wrens), AnnounceWrens));
            larks.Update(arrivals.Add, departures.Add);
            Assert.DoesNotContain(Wrens, departures);

            void AnnounceWrens() => wrens.Update(static _ => { }, static _ => { });
        }
        Assert.True(UpdateUntil(larks, arrivals, () => departures.Contains(Wrens), static () => { }));
        Assert.Single(arrivals, Wrens);
        Assert.Single(departures, Wrens);
    }

    bool UpdateUntil(LanDiscovery discovery, List<string> found, Func<bool> isDone, Action meanwhile)
    {
        for (int i = 0; i < 600 && !isDone(); i++)
        {
            meanwhile();
            discovery.Update(found.Add, departures.Add);
            Loop.Step(0.02f);
            Thread.Sleep(1);
        }
        return isDone();
    }
}
