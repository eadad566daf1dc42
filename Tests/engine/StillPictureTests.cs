using Engine;

namespace Plumefrolic.Tests;

public sealed class StillPictureTests : WorldTest
{
    /// <summary>Steps over some frames, of which only the last is drawn.</summary>
    static bool IsOldPictureShown(bool isHeld, int frames = 1)
    {
        for (int i = 0; i < frames; i++) Loop.Step(0.01f);
        if (isHeld) StillPicture.Hold();
        return StillPicture.UseRequest();
    }

    /// <summary>The hold ends by itself, and never shows what was visible before a pause.</summary>
    [Fact]
    public void Only_the_previous_frame_may_be_shown_again()
    {
        IsOldPictureShown(isHeld: false);
        Assert.True(IsOldPictureShown(isHeld: true));
        Assert.False(IsOldPictureShown(isHeld: false));
        Assert.False(IsOldPictureShown(isHeld: true, frames: 2));
        Assert.True(IsOldPictureShown(isHeld: true));
    }
}
