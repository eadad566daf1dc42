namespace Plumefrolic.Server;

/// <summary>The optional functions of a server.</summary>
/// <param name="ContentFolder">Packed content to publish; without it, games use their own.</param>
/// <param name="AllowsCheats">Whether testers may get whatever they want.</param>
/// <param name="IsPublic">Whether anybody can connect. Then there are limits for new accounts, and for rounds that end too soon.</param>
public sealed record ServerOptions(string? ContentFolder = null, bool AllowsCheats = false, bool IsPublic = false);
