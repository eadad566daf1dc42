namespace Plumefrolic;

/// <summary>A lesson in the options' help.</summary>
/// <param name="mID">The lesson's ID.</param>
/// <param name="m_helpName">The key of its name.</param>
public sealed record HelpData(uint mID, string m_helpName);
