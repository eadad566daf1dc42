namespace Plumefrolic.Server;

/// <summary>What a server does beyond playing.</summary>
/// <param name="ContentFolder">Packed content to publish; without it, games play with their own.</param>
/// <param name="AnswersCheats">Testers may have whatever they want.</param>
public sealed record ServerExtras(string? ContentFolder = null, bool AnswersCheats = false);
