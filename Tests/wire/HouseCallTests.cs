using Engine;

namespace Plumefrolic.Tests;

/// <summary>Two games on one machine stand for two in a house.</summary>
public sealed class HouseCallTests : WorldTest
{
    readonly List<string> heard = [], gone = [];

    [Fact]
    public void Who_calls_is_heard_once_and_missed_when_silent()
    {
        using var larks = new HouseCall("Larks:1");
        using (var wrens = new HouseCall("Wrens:2"))
            Assert.True(Hear(larks, () => heard.Count > 0, () => wrens.Hear(static _ => { }, static _ => { })));
        Assert.True(Hear(larks, () => gone.Count > 0, static () => { }));
        Assert.Equal("Wrens:2", Assert.Single(heard));
        Assert.Equal("Wrens:2", Assert.Single(gone));
    }

    bool Hear(HouseCall ear, Func<bool> isDone, Action meanwhile)
    {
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
