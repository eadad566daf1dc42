namespace NetMessage;

/// <summary>Limits of the protocol that both ends rely on.</summary>
public static class SIZE_DEFINE
{
    /// <summary>The longest record, and the size of every buffer that holds one.</summary>
    public const int MAX_PACKET_SIZE = 61440;
    public const int MAX_HEADER_SIZE = 4;
    public const int MAX_SEQUENCE_SIZE = 2;
    public const int MAX_MD5HASH_SIZE = 32;
    public const int MAX_BUF_SIZE = 65535;
    public const int MAX_SHOT_X = 10;
    public const int MAX_ID_SIZE = 30;
    public const int MAX_SINGLE_GAME_KEY_LEN = 64;
    public const int MAX_SINGLE_GAME_HOLE = 9;
    public const int MAX_GAME_CONTROL_PLAY_DATA_SIZE = 100;
    public const int MAX_CHAR_DECK_COUNT = 6;

    /// <summary>The slot value of an item that nobody wears.</summary>
    public const byte NOT_EQUIP = 255;
}
