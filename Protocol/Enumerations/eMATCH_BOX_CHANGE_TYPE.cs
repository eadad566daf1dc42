namespace NetMessage;

public enum eMATCH_BOX_CHANGE_TYPE : byte
{
    UPGRADE = 0,
    CHANGE = 1,
}
