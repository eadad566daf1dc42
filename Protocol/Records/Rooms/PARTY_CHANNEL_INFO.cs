namespace NetMessage;

public class PARTY_CHANNEL_INFO
{
    public sbyte[] domainName = new sbyte[40];
    public ushort serverPort;
    public int partySerial;
}
