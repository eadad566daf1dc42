namespace Q4;

/// <summary>The settings keys for the testers' input at the login.</summary>
static class LoginDefine
{
    public const string ID_KEY = "LoginID", IP_KEY = "LoginIP", PORT_KEY = "LoginPort";

    public const string TEST_SERVER_IP = "127.0.0.1", ULMAR_PORT = "10003";
}
