namespace Plumefrolic;

/// <summary>What can happen in a scene of the story.</summary>
public enum StoryDeed
{
    /// <summary>Somebody says a text; with nobody it is told.</summary>
    Say,

    /// <summary>The picture of a course lies behind everybody. One of its holes may stand for it.</summary>
    Bg,

    /// <summary>Somebody comes in, in place of the one on that side.</summary>
    Enter,
    Face,
    Move,
    Leave,
    Sound,
    Music,

    /// <summary>Something happens in the round, by one of <see cref="DramaCommands"/>.</summary>
    Send,

    /// <summary>Another scene follows at once.</summary>
    Next,
}
