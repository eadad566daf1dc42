namespace Plumefrolic;

/// <summary>The open invitational. Nobody has been invited yet.</summary>
public sealed class OpenInvitationalManager : Singleton<OpenInvitationalManager>
{
    /// <summary>Which of its rounds is played.</summary>
    public int PlayRoundIndex { get; set; }

    public OpenInvitationalRule? GetRule() => null;
}
