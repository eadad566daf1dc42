namespace NetMessage;

/// <summary>The round's best distances.</summary>
public class ROUNDBESTINFO
{
    public float bestDrive;
    public float bestChipin; // longest chip-in
    public float bestLongPutting;
}
