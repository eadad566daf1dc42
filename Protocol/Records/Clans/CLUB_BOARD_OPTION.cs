namespace NetMessage;

/// <summary>Who may write on the clan board.</summary>
public class CLUB_BOARD_OPTION
{
    public byte writeAll; // 1: the leaders of the clan may write
    public byte writeAce;
    public byte writeMember; // all other members
}
