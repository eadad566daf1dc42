namespace Plumefrolic;

/// <summary>A note on the clan's board.</summary>
public sealed record ClubNoticeChatData(short SlotId, ClanNote Note, DateTime Time)
{
    public bool IsMine => Note.Player == Login.playerID;
}
