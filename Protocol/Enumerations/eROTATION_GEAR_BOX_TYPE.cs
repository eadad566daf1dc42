namespace NetMessage;

public enum eROTATION_GEAR_BOX_TYPE : byte
{
    eROTATION_GEAR_BOX5 = 1,
    eROTATION_GEAR_BOX4TO5 = 2,
}
