namespace NetMessage;

/// <summary>One weekly mission.</summary>
public class MISSION_WEEKLY_INFO : MISSION_DAILY_INFO;
