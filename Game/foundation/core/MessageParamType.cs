namespace Plumefrolic;

public enum MessageParamType
{
    STRING,
    GAMEOBJECT,
    OBJECT,
}
