namespace NetMessage;

/// <summary>Who may write on the clan board.</summary>
public class CLUB_BOARD_OPTION
{
    public byte writeAll; // 1: every member may write
    public byte writeAce;
    public byte writeMember;
}
