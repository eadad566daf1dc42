namespace Plumefrolic.Server;

/// <summary>So many of an item, or so much money.</summary>
readonly record struct Payment(eITEM_TYPE Kind, int Count, int ItemId = 0);
