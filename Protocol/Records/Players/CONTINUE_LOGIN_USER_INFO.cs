namespace NetMessage;

/// <summary>The account's state in the consecutive-login event.</summary>
public class CONTINUE_LOGIN_USER_INFO
{
    public eCONTINUE_LOGIN_STATE userState; // account state in the event
    public eCHAR_TYPE nowCharType; // character currently in the event
}
