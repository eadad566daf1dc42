namespace NetMessage;

/// <summary>Daily logins counted for the new- or returning-player event.</summary>
public class USER_CRITERION_DAILY_LOGIN_INFO
{
    public byte loginCount;
    public DBTIMESTAMP lastLoginDate = new();
}
