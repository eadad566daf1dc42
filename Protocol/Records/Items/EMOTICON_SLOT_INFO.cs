namespace NetMessage;

/// <summary>One emoticon slot and the emoticon equipped in it.</summary>
public class EMOTICON_SLOT_INFO
{
    public int slotIndex;
    public int equipEmoticon;
}
