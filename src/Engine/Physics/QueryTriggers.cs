namespace Farshot.Engine.Physics;

/// <summary>Whether a query meets the shapes of triggers.</summary>
public enum QueryTriggers { Ignore, Include, Only }
