namespace Plumefrolic;

/// <summary>Something that the options' help explains.</summary>
/// <param name="mID">The lesson that is played.</param>
/// <param name="m_helpName">The key of its name.</param>
public sealed record HelpData(uint mID, string m_helpName);
