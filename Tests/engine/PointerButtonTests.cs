using Engine;

namespace Plumefrolic.Tests;

public class PointerButtonTests
{
    /// <summary>
    /// For each frame: how often the button has gone down since the last one, and its current state ("v" down, "-" up, "x" up because
    /// another window has come to the front).
    /// </summary>
    [Theory]
    [InlineData("1v 0v 0-", "Began Moved Ended")]
    [InlineData("1- 0-", "Began Ended")] // released before the frame looked
    [InlineData("1v 1- 0- 0- 0-", "Began Ended Began Ended")] // the second click of a slow double click lies between two frames
    [InlineData("1v 1v 0v 0-", "Began Ended Began Ended")] // released and pressed again between two frames
    [InlineData("2- 0- 0- 0- 0-", "Began Ended Began Ended")]
    [InlineData("1v 0v 0x 0-", "Began Moved Cancelled")]
    [InlineData("0v 0v 0-", "")] // pressed outside of the window
    public void Every_press_is_reported_completely(string frames, string expected)
    {
        var button = new PointerButton();
        var phases = new List<TouchPhase>();
        foreach (string frame in frames.Split(' '))
            if (button.GetNextPhase(frame[0] - '0', frame[1] == 'v', hasLostFocus: frame[1] == 'x') is { } phase) phases.Add(phase);
        Assert.Equal(expected, string.Join(' ', phases));
    }
}
