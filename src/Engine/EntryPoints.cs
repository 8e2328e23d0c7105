namespace Farshot.Engine;

// Lifecycle phases of a service, in the order in which they run. Within a phase, and at disposal, services run in the order
// of their registration.

/// <summary>Called once when all services exist.</summary>
public interface IInitialize { void Initialize(); }

/// <summary>Called once when every service is initialized.</summary>
public interface IPostInitialize { void PostInitialize(); }

/// <summary>Called once before the first tick.</summary>
public interface IStart { void Start(); }

/// <summary>Called every frame, before the components' updates.</summary>
public interface ITick { void Tick(); }
