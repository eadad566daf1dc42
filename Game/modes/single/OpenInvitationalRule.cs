namespace Plumefrolic;

/// <summary>How a group of the open invitational plays.</summary>
public sealed class OpenInvitationalRule
{
    public byte spendCountLimitIndex;
}
