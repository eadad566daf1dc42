namespace NetMessage;

/// <summary>The settings of a clan as created or edited.</summary>
public class CLUB_MAIN_INFO
{
    public char[] clubName = new char[30];
    public int outsideMark; // emblem outer mark id
    public int insideMark; // emblem inner mark id
    public int joinScore;
    public byte joinOption; // non-zero: anyone may join; 0: joining needs approval
    public char[] introduction = new char[60];
    public sbyte[] nationalCode = new sbyte[3]; // country code
}
