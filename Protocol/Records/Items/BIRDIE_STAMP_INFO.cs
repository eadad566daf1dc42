namespace NetMessage;

/// <summary>Progress of one birdie stamp card.</summary>
public class BIRDIE_STAMP_INFO
{
    public int id;
    public int checkBit; // bought stamps: bit (stamp index mod 32) set when that stamp is bought
    public byte rewardIndex; // number of reward steps completed (steps 0 to rewardIndex-1)
    public int reset_id; // reset id; the record applies only while it equals the stamp rule's reset id
}
