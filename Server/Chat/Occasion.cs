namespace Plumefrolic.Server;

/// <summary>The reason why a house player says something.</summary>
enum Occasion
{
    TALK,
    HELLO,

    /// <summary>Answers a private message.</summary>
    ANSWER,

    /// <summary>Greets a new friend.</summary>
    FRIEND,

    /// <summary>Thanks for a present.</summary>
    GIFT,

    /// <summary>Greets a new clan member.</summary>
    CLAN,

    /// <summary>Asks to join another player's clan.</summary>
    KNOCK,
}
