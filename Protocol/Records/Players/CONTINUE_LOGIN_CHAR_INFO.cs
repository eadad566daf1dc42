namespace NetMessage;

/// <summary>One character's state in the consecutive-login event.</summary>
public class CONTINUE_LOGIN_CHAR_INFO
{
    public eCHAR_TYPE charType;
    public eCONTINUE_LOGIN_STATE charState;
    public byte bestLoginCount;
}
