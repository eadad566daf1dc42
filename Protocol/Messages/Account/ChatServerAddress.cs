/*
 * Asks for the chat server's address (id 6001) and returns its IP, DNS name and port together with
 * a login key (id 7001).
 */
namespace NetMessage;

public sealed class sCHAT_REQ_SERVER_INFO : AsyncSocketClass
{
    public char[] loginId = new char[30];
    public ulong vexaKey;
}

public sealed class sCHAT_ANS_SERVER_INFO : Answer
{
    public int result;
    public sbyte[] server_ip = new sbyte[32];
    public sbyte[] server_dns = new sbyte[32];
    public int server_port;
    public int game_server_id;
    public int login_key;
}
