/*
 * Lets two HouseCall objects in one process hear each other, then disposes one and waits until the
 * other reports it gone. Both lists must end with exactly one entry for the lost caller.
 */
using Engine;

namespace Plumefrolic.Tests;

/// <summary>Two games on one machine stand for two in a house.</summary>
public sealed class HouseCallTests : WorldTest
{
    /// <summary>Other tests on this machine call, too.</summary>
    static readonly string Larks = $"Larks:{Environment.ProcessId}", Wrens = $"Wrens:{Environment.ProcessId}";

    readonly List<string> heard = [], gone = [];

    [Fact]
    public void Who_calls_is_heard_once_and_missed_when_silent()
    {
        using var larks = new HouseCall(Larks);
        using (var wrens = new HouseCall(Wrens))
            Assert.True(Hear(larks, () => heard.Contains(Wrens), () => wrens.Hear(static _ => { }, static _ => { })));
        Assert.True(Hear(larks, () => gone.Contains(Wrens), static () => { }));
        Assert.Single(heard, Wrens);
        Assert.Single(gone, Wrens);
    }

    bool Hear(HouseCall ear, Func<bool> isDone, Action meanwhile)
    {
        // At most 600 rounds of 0.02 s make 12 s of game time, while the sleep leaves real time
        // for the calls to travel.
        for (int i = 0; i < 600 && !isDone(); i++)
        {
            meanwhile();
            ear.Hear(heard.Add, gone.Add);
            Loop.Step(0.02f);
            Thread.Sleep(1);
        }
        return isDone();
    }
}
