namespace NetMessage;

/// <summary>Base of every message. A message's class name without its "s" is the name of its id.</summary>
public abstract class AsyncSocketClass;
