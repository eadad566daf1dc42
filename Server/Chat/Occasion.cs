namespace Plumefrolic.Server;

/// <summary>Why a house player says something.</summary>
enum Occasion
{
    TALK,
    HELLO,

    /// <summary>To a whisper.</summary>
    ANSWER,

    /// <summary>To a new friend.</summary>
    FRIEND,

    /// <summary>For a present.</summary>
    GIFT,

    /// <summary>To who joins the clan.</summary>
    CLAN,

    /// <summary>At the door of somebody else's clan.</summary>
    KNOCK,
}
