using Engine;

namespace Plumefrolic.Tests;

public class PointerButtonTests
{
    /// <summary>
    /// Each frame: how often the button went down since the last one, and how it stands now ("v" down, "-" up, "x" up because another
    /// window has come to the front).
    /// </summary>
    [Theory]
    [InlineData("1v 0v 0-", "Began Moved Ended")]
    [InlineData("1- 0-", "Began Ended")] // let go before the frame looked
    [InlineData("1v 1- 0- 0- 0-", "Began Ended Began Ended")] // the second click of a slow double click lies between two frames
    [InlineData("1v 1v 0v 0-", "Began Ended Began Ended")] // let go and pressed again between two frames
    [InlineData("2- 0- 0- 0- 0-", "Began Ended Began Ended")]
    [InlineData("1v 0v 0x 0-", "Began Moved Cancelled")]
    [InlineData("0v 0v 0-", "")] // went down outside of the window
    public void Every_press_is_told_whole(string frames, string told)
    {
        var button = new PointerButton();
        var phases = new List<TouchPhase>();
        foreach (string frame in frames.Split(' '))
            if (button.Next(frame[0] - '0', frame[1] == 'v', left: frame[1] == 'x') is { } phase) phases.Add(phase);
        Assert.Equal(told, string.Join(' ', phases));
    }
}
