namespace Plumefrolic.Content;

/// <summary>Looks for one kind of fault in the tables.</summary>
delegate void TableRule(TableBook tables);
