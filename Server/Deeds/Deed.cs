namespace Plumefrolic.Server;

/// <summary>Something that a player has done, in the words of the tables of missions.</summary>
readonly record struct Deed(eMISSION_TYPE Kind, eMISSION_SUBTYPE Way, int Count);
