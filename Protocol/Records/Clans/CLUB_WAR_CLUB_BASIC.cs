namespace NetMessage;

/// <summary>A clan as a clan-war side: id, name and emblem.</summary>
public class CLUB_WAR_CLUB_BASIC
{
    public long clubUniqueId;
    public char[] clubName = new char[30];
    public int outsideMark; // emblem outer mark id
    public int insideMark; // emblem inner mark id
}
