namespace Farshot.Engine.Physics;

/// <summary>Whether a query includes the shapes of triggers.</summary>
public enum QueryTriggers { Ignore, Include, Only }
