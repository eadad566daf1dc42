namespace Plumefrolic;

/// <content>Golfers that nobody touches.</content>
public sealed partial class CPlayer
{
    CAutoPlayer? m_AutoPlayer;

    public CAutoPlayer AutoPlayer => m_AutoPlayer ??= Object.GetOrAdd<CAutoPlayer>();

    public bool IsAutoPlaying => GetNetPlayer()?.IsAutoPlaying == true;

    /// <summary>Whether this device finds out what becomes of the golfer's shots: those of the own one and, without a server, of the computer's.</summary>
    public bool IsPlayedHere => m_bMyPlayer || NoServerOpponent && IsAIPlayer();
}
