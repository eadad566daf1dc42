namespace Plumefrolic;

/// <summary>The player's mail. Only that some has come is known yet.</summary>
public sealed class MailManager : Singleton<MailManager>
{
    public bool IsReceiveNewMail { get; set; }
}
