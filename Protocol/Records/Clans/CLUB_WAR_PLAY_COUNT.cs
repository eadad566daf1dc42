namespace NetMessage;

/// <summary>A member's clan-war plays and the characters already used.</summary>
public class CLUB_WAR_PLAY_COUNT
{
    public short playCountRemain;
    public short playCountMax;
    public int usedCharBitData; // characters already used: bit (character type mod 32) set
    public byte active; // the member takes part
}
