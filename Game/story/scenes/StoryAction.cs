namespace Plumefrolic;

/// <summary>The actions in a scene of the story.</summary>
public enum StoryAction
{
    /// <summary>Somebody says a text. Without a speaker, it is a narration.</summary>
    Say,

    /// <summary>Shows the picture of a course as the background. The name can also be that of one of its holes.</summary>
    Bg,

    /// <summary>Somebody comes in, and replaces the character on that side.</summary>
    Enter,
    Face,
    Move,
    Leave,
    Sound,
    Music,

    /// <summary>Executes one of the <see cref="DramaCommands"/> in the round.</summary>
    Send,

    /// <summary>Continues with another scene immediately.</summary>
    Next,
}
