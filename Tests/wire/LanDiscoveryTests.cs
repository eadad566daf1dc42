using Engine;

namespace Plumefrolic.Tests;

/// <summary>Each game on this computer plays the part of one on another computer in the house.</summary>
public sealed class LanDiscoveryTests : WorldTest
{
    /// <summary>The names are unique, because other tests on this computer announce themselves, too.</summary>
    static readonly string Larks = $"Larks:{Environment.ProcessId}", Wrens = $"Wrens:{Environment.ProcessId}",
        Finches = $"Finches:{Environment.ProcessId}";

    readonly List<string> heard = [], gone = [];

    [Fact]
    public void A_neighbour_is_announced_once_and_missed_when_silent()
    {
        using var larks = new LanDiscovery(Larks);
        using (var wrens = new LanDiscovery(Wrens))
        {
            Assert.True(Hear(larks, heard, () => heard.Contains(Wrens), Call));
            Loop.Step(10f); // as if a player dragged the window of Larks
            using var finches = new LanDiscovery(Finches);
            List<string> others = [];
            Assert.True(Hear(finches, others, () => others.Contains(Wrens), Call));
            larks.Update(heard.Add, gone.Add);
            Assert.DoesNotContain(Wrens, gone);

            void Call() => wrens.Update(static _ => { }, static _ => { });
        }
        Assert.True(Hear(larks, heard, () => gone.Contains(Wrens), static () => { }));
        Assert.Single(heard, Wrens);
        Assert.Single(gone, Wrens);
    }

    bool Hear(LanDiscovery discovery, List<string> found, Func<bool> isDone, Action meanwhile)
    {
        for (int i = 0; i < 600 && !isDone(); i++)
        {
            meanwhile();
            discovery.Update(found.Add, gone.Add);
            Loop.Step(0.02f);
            Thread.Sleep(1);
        }
        return isDone();
    }
}
