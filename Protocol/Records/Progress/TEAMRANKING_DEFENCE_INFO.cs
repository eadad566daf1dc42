namespace NetMessage;

/// <summary>The defence decks a player set for the team match, one per par type, and the defence caddie.</summary>
public class TEAMRANKING_DEFENCE_INFO
{
    public int par5; // defence deck for par-5 holes: three character types packed as first*1000000 + second*1000 + third
    public int par4; // defence deck for par-4 holes, packed the same way
    public int par3; // defence deck for par-3 holes, packed the same way
    public eCADDIE_TYPE caddieType;
}
